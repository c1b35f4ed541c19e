import {useSpawnedModule} from '@lmco/core-runtime/views';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import {SurgePromptDeliveryDates} from '@lmco/fmodule-checkout-components/views';
import {createFormField} from '@lmco/smodule-form/views';
import {memo} from 'react';
import {FORM_FIELD_KEY} from '../ids';
import type {Msg} from '../messages';
import {selectShownHours} from '../shown';
import type {State} from '../state';
import {t} from '../texts';
import {DeliveryDatesComponentByState} from './delivery-dates-by-state';
import {NoSlots, NoTonightDelivery} from './notices';
import {useRefreshOnFocus} from './use-refresh-on-focus';

export type CheckoutDeliveryDatesProps = {
  readonly formInstanceId?: string | undefined;
  readonly deliveryDatesInstanceId: string;
  readonly prefixTestID?: string | undefined;
  readonly marginTop?: number;
  readonly marginBottom?: number;
};

type BlockProps = Omit<CheckoutDeliveryDatesProps, 'deliveryDatesInstanceId'> & {
  readonly state: State;
  readonly dispatch: (message: Msg) => void;
};

/** The block in the checkout: a separate card, or nothing if the order needs no time slot. */
export const DeliveryDatesBlock = memo<BlockProps>(({state, dispatch, prefixTestID}) => {
  if (state.type === 'Disabled') return null;
  const {isPickup} = state.data;
  const selected = state.type === 'Loaded' ? state.data.selectedSlot : undefined;
  return (
    <PageBlock title={t(isPickup ? 'shippingRate.pickupTimeTitle' : 'shippingRate.blockTitle')}>
      {state.type === 'Empty' ? (
        <NoSlots isPickup={isPickup} />
      ) : (
        <>
          {state.type === 'Loaded' && state.data.isTodayOver ? <NoTonightDelivery /> : null}
          <DeliveryDatesComponentByState state={state} dispatch={dispatch} prefixTestID={prefixTestID} />
        </>
      )}
      {selected?.isSurge && !selected.isFree && (
        <SurgePromptDeliveryDates price={selected.price.replace(/\D+$/, '')} />
      )}
    </PageBlock>
  );
});

/** A field of the checkout form, so that the screen can scroll to it if no time slot is chosen. */
export const NewCheckoutDeliveryDates = memo<CheckoutDeliveryDatesProps>(props => {
  const {formInstanceId, deliveryDatesInstanceId, prefixTestID, marginTop, marginBottom} = props;
  const [state, dispatch] = useSpawnedModule<State, Msg, State>(deliveryDatesInstanceId, selectShownHours);
  useRefreshOnFocus(dispatch);
  if (formInstanceId === undefined || !state || state.type === 'Disabled') return null;
  const Field = createFormField(formInstanceId);
  return (
    <Field fieldName={FORM_FIELD_KEY} style={{marginTop, marginBottom}}>
      {() => <DeliveryDatesBlock state={state} dispatch={dispatch} prefixTestID={prefixTestID} />}
    </Field>
  );
});
