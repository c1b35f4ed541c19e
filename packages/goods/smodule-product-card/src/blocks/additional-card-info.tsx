import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {GoodsPrice, Typography} from '@lmco/dsgn-sstm/views';
import {tVertical as t} from '../texts';

export type AdditionalCardInfoProps = {
  /** In roubles. */
  readonly price?: number | undefined;
  /** The pack holds several, so it is worth saying what it costs by volume. */
  readonly countTwoOrMore: boolean;
  readonly humanVolume: string;
};

/** "99,90 ₽ за 1 кг", or the volume alone. */
export const AdditionalCardInfo = ({price, countTwoOrMore, humanVolume}: AdditionalCardInfoProps) => {
  const {styles} = useStyles(stylesheet);
  const per = ` ${t('labels.per')} `;
  return (
    <Typography.BodyM allowFontScaling={false} numberOfLines={1} style={styles.text}>
      {countTwoOrMore && price ? (
        <>
          <GoodsPrice value={price} size="s" color="textSecondary" />
          {per}
        </>
      ) : null}
      {humanVolume}
    </Typography.BodyM>
  );
};

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  text: {paddingLeft: paddings.x6, color: colors.text.textSecondary},
}));
