import {CartService} from '@lmco/cart-service';
import {capitalizeFirstLetter} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {Fragment, memo} from 'react';
import {View} from 'react-native';
import {getDeliveryText, getPriceText} from '../describe-store';
import type {Store} from '../records';
import {t} from '../texts';
import {RetailerEmblem} from './retailer-emblem';

export const displayCurrency = (value: number): string => `${value}\u00a0₽`;

/** The cart counts in kopecks and never promises more than there is. */
export const formatValueByFlag = (value: number): number =>
  CartService.isEnabled ? Math.floor(value) : Math.round(value);

type Props = {
  readonly store: Store;
  /** How many of its products lie in the cart, and for how much. */
  readonly itemsInCart?: number;
  readonly total?: number;
};

/** Whose products follow: the retailer, when it comes, and what of it is in the cart. */
export const RetailerInfoRow = memo(({store, itemsInCart = 0, total = 0}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {name, appearance} = store.retailer;
  const texts = [
    capitalizeFirstLetter(getDeliveryText(store)),
    getPriceText(store),
    total > 0 && displayCurrency(formatValueByFlag(total)),
  ].filter(Boolean);
  return (
    <View style={styles.row}>
      <View>
        <RetailerEmblem appearance={appearance} size={48} />
        {itemsInCart > 0 && (
          <View style={styles.badge} accessible aria-label={t('inCart', {number: itemsInCart})}>
            <Typography.BodySBold style={styles.count}>{itemsInCart}</Typography.BodySBold>
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <Typography.BodyLBold numberOfLines={1}>{name}</Typography.BodyLBold>
        <View style={styles.terms}>
          {texts.map((text, place) => (
            <Fragment key={String(text)}>
              {place > 0 && <View style={styles.divider} />}
              <Typography.BodyS style={styles.quiet}>{text}</Typography.BodyS>
            </Fragment>
          ))}
        </View>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: {...components.rowAI, gap: paddings.x6, width: '100%'},
  badge: {
    position: 'absolute',
    right: -6,
    top: -6,
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 20,
    height: 20,
    borderRadius: roundings.Rounded,
    borderWidth: 2,
    borderColor: colors.surface.surfacePrimary,
    backgroundColor: colors.surface.surfaceAccentBlack,
  },
  count: {color: colors.text.onDarkTextPrimary, fontSize: 11, lineHeight: 14},
  texts: {flex: 1, gap: paddings.x1},
  terms: {...components.rowAI, gap: paddings.x3},
  divider: {width: 4, height: 4, borderRadius: 2, backgroundColor: colors.text.textTertiary},
  quiet: {color: colors.text.textSecondary},
}));
