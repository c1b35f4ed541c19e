/*
 * Draws a card of profile rows and decides where the dividers go.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Children, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {ProfileLineControl, type ProfileLineControlProps} from './profile-line-control';

type Props = PropsWithChildren<{
  /**
   * The divider is left out of the row's props because the card works it out. The id serves only
   * as the key.
   */
  readonly items?: readonly (Omit<ProfileLineControlProps, 'hasBottomDivider'> & {readonly id: string})[];
  readonly testID?: string;
}>;

/** A card of rows. Whatever else belongs on it comes as children, below them. */
export const Menu = ({items = [], testID, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  // Counting through toArray skips null and false, so a child switched off by a condition leaves
  // no divider below the last row. Three rows alone get two dividers, with a child three.
  const hasChildren = Children.toArray(children).length > 0;
  return (
    <View style={styles.card} testID={testID}>
      {items.map(({id, ...item}, index) => (
        <ProfileLineControl key={id} {...item} hasBottomDivider={hasChildren || index < items.length - 1} />
      ))}
      {children}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    marginBottom: paddings.x6,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
