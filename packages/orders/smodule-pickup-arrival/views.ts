export {makeHereIComeStore} from './src/store';
export {ArrivalButton} from './src/views/arrival-button';
export {HereIComeButton} from './src/views/here-i-come-button';
export {HereIComeOnboarding} from './src/views/here-i-come-onboarding';
export {useHereIComeParams, useIAmHereState, useShouldAbleToPress} from './src/views/hooks';
export {HowToTake} from './src/views/how-to-take';
export {ChooseHowToTakeOrderModal, ConfirmationInStoreModal, OnParkingModal} from './src/views/modals';
