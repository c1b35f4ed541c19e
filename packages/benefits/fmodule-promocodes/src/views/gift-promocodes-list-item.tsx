import {IconNames} from '@lmco/dsgn-sstm';
import {SnippetPromoCodeNew} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

export type GiftPromocode = {
  readonly value: string;
  readonly isCopied: boolean;
  readonly title: string;
  readonly description: string;
  readonly endsAt: {readonly text: string};
  readonly deliveryType: string;
};

type Props = {
  readonly promocode: GiftPromocode;
  readonly onPromoCodeDetailsPress: (value: string) => void;
  readonly onCopyPromoPress: () => void;
  readonly onApplyPromoPress: (value: string) => void;
};

/** A list item with a promo code that was given to the customer. */
export const GiftPromocodesListItem = memo(
  ({promocode, onPromoCodeDetailsPress, onCopyPromoPress, onApplyPromoPress}: Props) => {
    const {value, isCopied, title, description, endsAt, deliveryType} = promocode;
    return (
      <SnippetPromoCodeNew
        title={title}
        description={description}
        hasCheckBadge={isCopied}
        style={isCopied ? 'secondaryAccent' : 'secondaryDefault'}
        logo={{icon: IconNames.offerDiscountRound24}}
        endsAt={endsAt}
        deliveryType={deliveryType}
        onPress={() => onPromoCodeDetailsPress(value)}
        action={
          isCopied
            ? {text: t('goShopping'), onPress: onCopyPromoPress}
            : {text: t('applyPromoCode'), onPress: () => onApplyPromoPress(value)}
        }
        accessibilityLabel={t('accessibility.promocode', {
          description: `${title} ${description}`,
          deliveryType,
          endsAt: endsAt.text,
        })}
      />
    );
  },
);
