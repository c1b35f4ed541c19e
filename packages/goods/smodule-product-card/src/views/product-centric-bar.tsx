import {createStyleSheet, IconNames, type PictureSource, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {memo} from 'react';
import {View} from 'react-native';
import {PRODUCT_CARD_RETAILER_LOGO_SIZE} from '../measures';

export type ProductCentricBarProps = {
  /** When the store delivers. */
  readonly etaString: string;
  /** Pass the same object for every render. */
  readonly retailerLogo?: PictureSource | undefined;
};

/** When the product arrives and from which retailer, for lists with products of several stores. */
export const ProductCentricBar = memo(({etaString, retailerLogo}: ProductCentricBarProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.bar}>
      <View style={styles.eta}>
        <Icon name={IconNames.deliveryCourier16} size={16} color={theme.colors.text.textPrimary} />
        <Typography.BodyM numberOfLines={1} style={styles.text}>
          {etaString}
        </Typography.BodyM>
      </View>
      {retailerLogo ? <ZivavoVavImage source={retailerLogo} style={styles.logo} /> : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  bar: {
    ...components.rowAISB,
    gap: paddings.x2,
    marginBottom: paddings.x4,
    paddingHorizontal: paddings.x2,
  },
  eta: {...components.rowAI, flexShrink: 1, gap: paddings.x2},
  text: {flexShrink: 1},
  logo: {
    width: PRODUCT_CARD_RETAILER_LOGO_SIZE,
    height: PRODUCT_CARD_RETAILER_LOGO_SIZE,
    borderRadius: roundings.Rounded,
  },
}));
