import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly onBackPress: () => void;
  readonly isSelectionWithImage: boolean;
  readonly isShowListSkeleton: boolean;
};

/** The back button, which floats above the screen. */
export const RestaurantsSelectionHeaderControls = memo((props: Props) => {
  const hasImage = props.isSelectionWithImage && !props.isShowListSkeleton;
  const {styles} = useStyles(stylesheet, {hasImage});
  return (
    <View style={styles.row} pointerEvents="box-none">
      <ButtonRound
        icon={IconNames.arrowsArrowLeft24}
        accessibilityLabel={t('accessibility.back')}
        onPress={props.onBackPress}
        prefixTestID="SelectionBack"
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}, {insets}) => ({
  row: {
    position: 'absolute',
    top: insets.top,
    left: 0,
    right: 0,
    zIndex: 1,
    flexDirection: 'row',
    paddingTop: paddings.x4,
    variants: {
      hasImage: {true: {paddingHorizontal: paddings.x8}, false: {paddingHorizontal: paddings.x4}},
    },
  },
}));
