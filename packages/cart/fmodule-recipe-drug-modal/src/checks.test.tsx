import {CartService} from '@lmco/cart-service';
import {closeScreen, navigationService} from '@lmco/smodule-navigation';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {beforeEach, expect, it, vi} from 'vitest';
import {useHandleCheckPrescriptionDrug} from './views/use-handle-check-prescription-drug';
import {useWarnBeforeDelivery} from './views/use-warn-before-delivery';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const navigation = {navigate: vi.fn()};
vi.mock('@lmco/smodule-navigation', {spy: true});
vi.mock('@lmco/smodule-navigation/views', () => ({useNavigation: () => navigation}));

const Probe = ({run}: {readonly run: () => void}) => {
  run();
  return null;
};

const use = async <Result,>(hook: () => Result): Promise<Result> => {
  let result: Result | undefined;
  const run = () => {
    result = hook();
  };
  await act(() => createRoot(document.createElement('div')).render(<Probe run={run} />));
  return result!;
};

const onContinue = vi.fn();
beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(CartService, 'isEnabled', 'get').mockReturnValue(true);
});

it('continues if the order is for pickup, and asks for a pharmacy otherwise', async () => {
  const method = vi.spyOn(CartService, 'getCurrentShippingMethodKind').mockReturnValue('PICKUP');
  const check = await use(useHandleCheckPrescriptionDrug);
  check({onCheckCompleted: onContinue});
  expect([onContinue.mock.calls.length, navigation.navigate.mock.calls.length]).toEqual([1, 0]);
  method.mockReturnValue('BY_COURIER');
  vi.spyOn(navigationService, 'getCurrentRoute').mockReturnValue({name: 'FavoriteScreen'});
  check({onCheckCompleted: onContinue});
  expect(onContinue).toHaveBeenCalledTimes(1);
  expect(navigation.navigate).toHaveBeenCalledWith('MODAL_DRUG_PICKUP_STORE_SELECT', {
    flags: {analyticsParams: {sourcePickup: 'favourite'}},
  });
});

it('asks before prescription drugs are switched to delivery, and changes nothing unless the customer agrees', async () => {
  const items = [{storeId: '601', product: {prescriptionDrug: true}}];
  vi.spyOn(CartService, 'getExtendedCartLegacy').mockReturnValue({cart: {items}} as never);
  (await use(() => useWarnBeforeDelivery('7')))(onContinue);
  expect([onContinue.mock.calls.length, navigation.navigate.mock.calls.length]).toEqual([1, 0]);
  (await use(() => useWarnBeforeDelivery('601')))(onContinue);
  expect(onContinue).toHaveBeenCalledTimes(1);
  const accept = navigation.navigate.mock.calls[0]?.[1].onAcceptHandler;
  const route = vi.spyOn(navigationService, 'getCurrentRoute');
  route.mockReturnValue({name: 'MODAL_PRESCRIPTION_DRUG_WARNING'});
  accept();
  // The second press of a double tap.
  route.mockReturnValue({name: 'CartScreen'});
  accept();
  expect(onContinue).toHaveBeenCalledTimes(2);
  expect(vi.mocked(closeScreen).mock.calls).toEqual([['MODAL_PRESCRIPTION_DRUG_WARNING']]);
});
