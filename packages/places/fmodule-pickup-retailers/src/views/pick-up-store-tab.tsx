import type {Msg} from '../messages';
import type {State} from '../state';
import {PickupList} from './pickup-list';

type Props = {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
  readonly screenTestID?: string;
};

/** The same list inside a tab, whose screen has a header of its own. */
export const PickUpStoreTab = ({state, dispatch, screenTestID = 'PickUpStoreTab'}: Props) => (
  <PickupList state={state} dispatch={dispatch} screenTestID={screenTestID} />
);
