import {getMissingRoubles} from '@lmco/core-utils';
import {PriceButton} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {NumberFormatter} from '@lmco/utils-formatters';
import {t} from '../texts';

export type ButtonWithProgressProps = {
  readonly giftPrice: number;
  readonly currentPrice: number;
  readonly priceForGift: number;
  readonly isLoading?: boolean;
  readonly onPress: () => void;
};

/** Shows how much is missing for the gift. When nothing is, it becomes the button that takes the gift. */
export const ButtonWithProgress = (props: ButtonWithProgressProps) => {
  const {giftPrice, currentPrice, priceForGift, isLoading, onPress} = props;
  const remaining = getMissingRoubles(priceForGift, currentPrice);
  const isReached = remaining === 0;
  // Without a minimum total, the gift is always reached, so this never divides by 0.
  const remainingPercent = isReached ? 0 : (remaining / priceForGift) * 100;
  const spokenPrice = formatAccessibilityPrice(giftPrice);
  return (
    <PriceButton
      title={isReached ? t('take') : t('conditionOfReceipt', {price: NumberFormatter.format(remaining)})}
      price={giftPrice}
      showPrice={isReached}
      isPriceWithDecimal={false}
      isLoading={isLoading}
      remainingProgressWidth={`${remainingPercent}%`}
      accessibilityRole={isReached ? 'button' : 'progressbar'}
      accessibilityValue={isReached ? {} : {min: 0, max: 100, now: Math.round(100 - remainingPercent)}}
      accessibilityLabel={
        isReached
          ? t('accessibility.screen.takeButton', {price: spokenPrice})
          : t('accessibility.screen.conditionButtonTitle', {
              giftPrice: spokenPrice,
              remainingPrice: formatAccessibilityPrice(remaining),
            })
      }
      onPress={isReached ? onPress : undefined}
      prefixTestID="GiftScreen"
    />
  );
};
