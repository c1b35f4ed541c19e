import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

export type DescriptionProps = {
  readonly title: string;
  readonly subtitle?: string | undefined;
  /** So many lines of the title show. */
  readonly titleLines?: number;
};

/** A heading and a quiet text under it, which readers hear one after the other. */
export const Description = memo(({title, subtitle, titleLines}: DescriptionProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View accessible={false} style={styles.column}>
      <Typography.BodyM role="heading" numberOfLines={titleLines}>
        {title}
      </Typography.BodyM>
      {subtitle ? <Typography.BodyM style={styles.quiet}>{subtitle}</Typography.BodyM> : null}
    </View>
  );
});

export type ProductMainContentInfoProps = {
  readonly productName: string;
  /** What the customer chose for a dish. */
  readonly productComposition?: string | undefined;
};

/** What a row of the cart is about. */
export const ProductMainContentInfo = ({productName, productComposition}: ProductMainContentInfoProps) => (
  <Description title={productName} subtitle={productComposition} titleLines={2} />
);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  column: {gap: paddings.x1},
  quiet: {color: colors.text.textSecondary},
}));
