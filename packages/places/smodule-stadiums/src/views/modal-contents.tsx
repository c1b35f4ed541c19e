import {ModalCardContent} from '@lmco/dsgn-sstm/views';
import stadium from '../../assets/stadium.webp';
import {t} from '../texts';

type Button = {readonly title: string; readonly onPress: () => void; readonly isBusy?: boolean};

type CardProps = {
  readonly title: string;
  readonly description: string;
  readonly main: Button;
  readonly other: Button;
};

const Card = ({title, description, main, other}: CardProps) => (
  <ModalCardContent
    imageSource={stadium}
    title={title}
    description={description}
    isNarrow
    buttons={[
      {
        key: 'main',
        type: 'default',
        size: 'xl',
        title: main.title,
        isLoading: main.isBusy,
        onPress: main.onPress,
      },
      {
        key: 'other',
        type: 'default',
        size: 'xl',
        buttonStyle: 'secondary',
        title: other.title,
        isDisabled: main.isBusy,
        onPress: other.onPress,
      },
    ]}
  />
);

type KnowProps = {readonly onRestaurantPress: () => void; readonly onLaterPress: () => void};

export const FoodAtTheStadiumKnowModalContent = ({onRestaurantPress, onLaterPress}: KnowProps) => (
  <Card
    title={t('knowModal.title')}
    description={t('knowModal.description')}
    main={{title: t('knowModal.restaurantsButtonText'), onPress: onRestaurantPress}}
    other={{title: t('knowModal.laterButtonText'), onPress: onLaterPress}}
  />
);

type UnavailableProps = {readonly onStoresScreenPress: () => void; readonly onLaterPress: () => void};

export const FoodAtTheStadiumUnavailableModalContent = ({
  onStoresScreenPress,
  onLaterPress,
}: UnavailableProps) => (
  <Card
    title={t('unavailableModal.title')}
    description={t('unavailableModal.description')}
    main={{title: t('unavailableModal.showStoresButtonText'), onPress: onStoresScreenPress}}
    other={{title: t('unavailableModal.changeAddressButtonText'), onPress: onLaterPress}}
  />
);

type QuestionProps = {
  /** Whether the order is being moved to the stadium's address. */
  readonly isChangingAddress: boolean;
  readonly onYesPress: () => void;
  readonly onNoPress: () => void;
};

export const YouInTheStadiumModalContent = ({isChangingAddress, onYesPress, onNoPress}: QuestionProps) => (
  <Card
    title={t('youInStadiumModal.title')}
    description={t('youInStadiumModal.description')}
    main={{title: t('youInStadiumModal.yesButtonText'), onPress: onYesPress, isBusy: isChangingAddress}}
    other={{title: t('youInStadiumModal.noButtonText'), onPress: onNoPress}}
  />
);
