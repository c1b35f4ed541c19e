import {EIllustrations} from '@lmco/dsgn-sstm';
import {ModalCardContent} from '@lmco/dsgn-sstm/views';
import {openingDateLabel} from '@lmco/smodule-delivery-details';
import {combineTestID} from '@lmco/utils-views';
import {t} from '../texts';
import type {AuxButtonMode} from '../types';

export type RestaurantPausedContentProps = {
  readonly onBack: () => void;
  readonly auxButtonMode: AuxButtonMode;
  readonly onContinuePress: () => void;
  readonly onRestaurantsListPress: () => void;
  /** Whether the next step adds a dish to the cart. */
  readonly isAddingDish?: boolean;
  readonly openingAt?: string | undefined;
  readonly isFull?: boolean | undefined;
  readonly testID: string;
};

/** Says that a restaurant accepts no orders now, when it will, and what the customer can do until then. */
export const RestaurantPausedContent = ({
  onBack,
  auxButtonMode,
  onContinuePress,
  onRestaurantsListPress,
  isAddingDish = false,
  openingAt,
  isFull = false,
  testID,
}: RestaurantPausedContentProps) => {
  const {shortened} = openingDateLabel(openingAt);
  const closedText = shortened ? `${t('info')}.\n${shortened}` : t('info');
  const isGoingBack = auxButtonMode === 'goBack';
  return (
    <ModalCardContent
      imageSource={EIllustrations.IllustrationMCartGoods}
      title={t('title')}
      description={isFull ? t('infoFull') : closedText}
      buttons={[
        {
          key: 'continue',
          type: 'default',
          size: 'xl',
          title: {text: t(isAddingDish ? 'addToCart' : 'continueButtonTitle'), style: 'semibold'},
          onPress: onContinuePress,
          prefixTestID: combineTestID(testID, 'Continue'),
        },
        {
          key: 'aux',
          type: 'default',
          size: 'xl',
          buttonStyle: 'secondary',
          title: {text: t(isGoingBack ? 'goBack' : 'selectAnother'), style: 'semibold'},
          onPress: isGoingBack ? onBack : onRestaurantsListPress,
          prefixTestID: combineTestID(testID, 'Aux'),
        },
      ]}
    />
  );
};
