import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {getNameLines} from '../snippets/size';

export type DescriptionProps = {
  readonly title: string;
  readonly subtitle?: string | undefined;
  readonly maxTitleLines?: number;
  readonly isHeading?: boolean;
  /** The product isn't available any more, so its title is grey. */
  readonly isGrey?: boolean | undefined;
  readonly style?: StyleProp<ViewStyle>;
};

/** A title with a grey text below it. Screen readers read them one after the other. */
export const Description = memo((props: DescriptionProps) => {
  const {title, subtitle, maxTitleLines, isHeading = true, isGrey, style} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <View accessible={false} style={[styles.column, style]}>
      <Typography.BodyM
        role={isHeading ? 'heading' : undefined}
        numberOfLines={maxTitleLines}
        style={isGrey && styles.gone}
      >
        {title}
      </Typography.BodyM>
      {subtitle ? <Typography.BodyS style={styles.quiet}>{subtitle}</Typography.BodyS> : null}
    </View>
  );
});

export type ProductMainContentInfoProps = {
  readonly productName: string;
  /** The size of the product, or the selected options of a dish. */
  readonly productComposition?: string | undefined;
} & Pick<DescriptionProps, 'isGrey' | 'style'>;

/** Which product a row of the cart is about. */
export const ProductMainContentInfo = (props: ProductMainContentInfoProps) => (
  <Description
    title={props.productName}
    subtitle={props.productComposition}
    maxTitleLines={getNameLines()}
    isHeading={false}
    isGrey={props.isGrey}
    style={props.style}
  />
);

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  column: {gap: paddings.x1},
  quiet: {color: colors.text.textTertiary},
  gone: {color: colors.text.textTertiary},
}));
