import {useSpawnedModule} from '@lmco/core-runtime/views';
import {IconNames} from '@lmco/dsgn-sstm';
import {BottomSheet} from '@lmco/dsgn-sstm/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import type {ReactNode} from 'react';
import {useState} from 'react';
import {stadiums, stadiumsInstanceModuleId} from '../ids';
import type {Msg} from '../messages';
import {
  changeAddressPressMsg,
  goBackMsg,
  imInTheStadiumPressMsg,
  navigateToFoodAtTheStadiumMsg,
  storesScreenPressMsg,
} from '../messages';
import type {State} from '../state';
import {selectorYouInTheStadiumModal} from '../state';
import {
  FoodAtTheStadiumKnowModalContent,
  FoodAtTheStadiumUnavailableModalContent,
  YouInTheStadiumModalContent,
} from './modal-contents';

export {t} from '../texts';

type Params = {readonly screenTestID?: string} | undefined;
type Props = ScreenProps<Params>;

const closeButton = {icon: IconNames.lineCross16};
const closeScreen = () => stadiums.dispatch(goBackMsg);

type SheetProps = {readonly testID: string; readonly children: (hide: () => void) => ReactNode};

/** The screen closes after its sheet has slid out. */
const Sheet = ({testID, children}: SheetProps) => {
  const [isVisible, setVisible] = useState(true);
  const hide = () => setVisible(false);
  return (
    <BottomSheet
      isVisible={isVisible}
      hasCloseButton
      closeButtonProps={closeButton}
      onClosePress={hide}
      onCloseCallback={closeScreen}
      testID={testID}
    >
      {children(hide)}
    </BottomSheet>
  );
};

export const FoodAtTheStadiumKnowModal = ({route}: Props) => (
  <Sheet testID={route.params?.screenTestID ?? 'FoodAtTheStadiumKnowModal'}>
    {hide => (
      <FoodAtTheStadiumKnowModalContent
        onRestaurantPress={() => stadiums.dispatch(navigateToFoodAtTheStadiumMsg)}
        onLaterPress={hide}
      />
    )}
  </Sheet>
);

export const FoodAtTheStadiumUnavailableModal = ({route}: Props) => (
  <Sheet testID={route.params?.screenTestID ?? 'FoodAtTheStadiumUnavailableModal'}>
    {() => (
      <FoodAtTheStadiumUnavailableModalContent
        onStoresScreenPress={() => stadiums.dispatch(storesScreenPressMsg)}
        onLaterPress={() => stadiums.dispatch(changeAddressPressMsg)}
      />
    )}
  </Sheet>
);

type DialogState = ReturnType<typeof selectorYouInTheStadiumModal>;

export const YouInTheStadiumModal = ({route}: Props) => {
  const [{isChangingAddress}, dispatch] = useSpawnedModule<State, Msg, DialogState>(
    stadiumsInstanceModuleId,
    selectorYouInTheStadiumModal,
  );
  return (
    <Sheet testID={route.params?.screenTestID ?? 'YouInTheStadiumModal'}>
      {hide => (
        <YouInTheStadiumModalContent
          isChangingAddress={isChangingAddress}
          onYesPress={() => dispatch(imInTheStadiumPressMsg)}
          onNoPress={hide}
        />
      )}
    </Sheet>
  );
};
