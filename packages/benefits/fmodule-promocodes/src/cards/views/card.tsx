import {SnippetPromoCodeNew} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import type {CardItem} from '../state';
import {t} from '../texts';

type Props = {
  readonly item: CardItem;
  /** On a white background, the card is grey. */
  readonly isOnWhite?: boolean;
  readonly dispatch: (message: Msg) => void;
};

/** One promo code. A press opens its details, and its button keeps the code for the next order. */
export const Card = memo(({item, isOnWhite = false, dispatch}: Props) => {
  const {title, description, promocode, endsAt, deliveryType, logo, isCopied} = item;
  const showInfo = () => dispatch(msgs.promotionCardPress(item));
  return (
    <SnippetPromoCodeNew
      style={isOnWhite ? 'secondaryDefault' : 'primaryDefault'}
      title={title}
      description={description}
      logo={{image: {uri: logo.url}}}
      endsAt={{text: endsAt.title}}
      deliveryType={deliveryType}
      hasCheckBadge={isCopied}
      withChevronRightHidden
      action={{
        text: t(isCopied ? 'actions.applied' : 'actions.apply'),
        onPress: isCopied ? showInfo : () => dispatch(msgs.copyPromoCode({promoCode: promocode})),
      }}
      onPress={showInfo}
      accessibilityLabel={`${title}. ${description}. ${endsAt.title}`}
      accessibilityHint={t('accessibility.showInfo')}
      testID={`PromoCodeCard.${promocode}`}
    />
  );
});
