import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {SHELF_CONTAINER_BORDER_RADIUS, ShelfHeader} from '@lmco/smodule-shelves/views';
import {combineTestID} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly onShowAll?: (() => void) | undefined;
  readonly testID?: string | undefined;
  readonly children: ReactNode;
};

/** Card around a shelf, as wide as the screen. The content has its own side padding. */
export const ShelfBlock = ({title, onShowAll, testID, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block} testID={testID}>
      <ShelfHeader title={title} onShowAll={onShowAll} testID={combineTestID(testID, 'Header')} />
      {children}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  block: {
    marginBottom: paddings.x4,
    paddingVertical: paddings.x8,
    borderRadius: SHELF_CONTAINER_BORDER_RADIUS,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
