import {getSupervisor, next, regModuleDefinition} from '@lmco/core-runtime';
import {daasMsgs} from '@lmco/smodule-daas-select-address';
import {moduleDefinition} from '@lmco/smodule-daas-select-address/views';
import {publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import {makeAnswer} from '@lmco/smodule-http';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import {initialState} from '../../../../smodule-daas-select-address/src/state';
import '../../handlers';
import {PointService} from '../../points/point-service';
import {CheckoutDraft} from '../draft';
import type {DraftItem} from '../draft-record';
import {DraftItemCard} from './draft-item-section';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

const at = (lat: number) => ({point: {lat, lon: 2}, data: {displayText: 'улица Мира'}, displayText: ''});
const draft: DraftItem = {
  slotId: '',
  paymentToolId: '',
  email: '',
  from: at(1),
  to: at(2),
  updateTimestamp: 1,
};
const routePoints = [1, 2].map(pointNo => ({
  pointNo,
  contact: {phone: '+79161234567'},
  address: {addressFull: 'Баумана, 36', coordinates: {lat: 3, lon: 4}},
}));

it('continues the draft even if a repeated claim arrives late', async () => {
  vi.spyOn(CheckoutDraft, 'shared', 'get').mockReturnValue({processFx: vi.fn()} as never);
  vi.spyOn(publicFeatureFlagsApi, 'getIsFeatureFlagEnabled').mockReturnValue([true, []] as never);
  const loading = {...moduleDefinition, init: () => next({...initialState, isFromLoading: true})};
  regModuleDefinition(loading);
  const [, {dispatch}] = getSupervisor().spawn(loading);
  const page = document.body.appendChild(document.createElement('div'));
  const root = createRoot(page);
  await act(() => root.render(<DraftItemCard item={draft} source="daas_main_page" />));
  await act(() => page.querySelector<HTMLElement>('[data-testid=ParcelDraft]')!.click());
  dispatch(daasMsgs.claimReceived(makeAnswer({data: {status: 'shipped', routePoints}}, {}) as never));
  expect(PointService.shared.to.coords.get()).toEqual(draft.to.point);
  await act(() => root.unmount());
});
