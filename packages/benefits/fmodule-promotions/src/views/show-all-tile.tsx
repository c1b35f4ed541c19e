import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type Props = {readonly width: number; readonly height: number; readonly onPress: () => void};

/** The last tile of a row. It opens all promotions. */
export const ShowAllTile = ({width, height, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ScalingArea onPress={onPress} style={[styles.tile, {width, height}]} testID="PromotionsShowAll">
      <Icon name={IconNames.chevronsChevronRight24} />
      <Typography.BodySBold style={styles.text}>{t('carousel.button')}</Typography.BodySBold>
    </ScalingArea>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: paddings.x3,
    padding: paddings.x4,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  text: {textAlign: 'center'},
}));
