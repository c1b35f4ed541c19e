import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Badge, CustomCrossComponentView, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

type DescriptionProps = {readonly title: string; readonly subtitle?: string | undefined};

/** The name of a product in a row; its row says it to screen readers. */
export const SnippetDescription = memo(({title, subtitle}: DescriptionProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.texts}>
      <Typography.BodyM aria-hidden numberOfLines={2}>
        {title}
      </Typography.BodyM>
      {subtitle ? <Badge content={subtitle} size="s" type="secondary" accessible={false} /> : null}
    </View>
  );
});

/** Ready texts; the kopecks begin with their comma. */
export type PriceParts = {readonly rouble: string; readonly penny: string};

type PriceProps = {
  readonly hasDiscount: boolean;
  readonly originalPriceParts: PriceParts;
  readonly totalPriceParts: PriceParts;
  /** The row around it says the price. */
  readonly isSilent?: boolean;
};

/** The price of a row, under the old one. */
export const SnippetPrice = memo((props: PriceProps) => {
  const {hasDiscount, originalPriceParts: before, totalPriceParts: now, isSilent = false} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.prices} aria-hidden={isSilent}>
      {hasDiscount ? (
        <View style={styles.before}>
          <Typography.BodySBold numberOfLines={1} style={styles.quiet}>
            {before.rouble}
            {before.penny}
          </Typography.BodySBold>
          <View style={styles.line}>
            <CustomCrossComponentView />
          </View>
        </View>
      ) : null}
      <Typography.BodyMBold numberOfLines={1}>
        {now.rouble}
        {now.penny}
      </Typography.BodyMBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  texts: {gap: paddings.x1},
  prices: {justifyContent: 'flex-end', alignItems: 'flex-start'},
  before: {marginBottom: -paddings.x2},
  quiet: {color: colors.text.textSecondary},
  line: {position: 'absolute', left: -1, right: -1, top: '36%', height: 5},
}));
