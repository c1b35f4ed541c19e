import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {ProfileLineControl, type ProfileLineControlProps} from './profile-line-control';

type Props = PropsWithChildren<{
  readonly items?: readonly (Omit<ProfileLineControlProps, 'hasBottomDivider'> & {readonly id: string})[];
  readonly testID?: string;
}>;

/** A card with rows. Other content can be added below them as children. */
export const Menu = ({items = [], testID, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.card} testID={testID}>
      {items.map(({id, ...item}) => (
        <ProfileLineControl key={id} {...item} hasBottomDivider={false} />
      ))}
      {children}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    // Together with the line height of 24, each row is 48 high.
    gap: paddings.x12,
    marginBottom: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x10,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
