import {answerType, defineModule, getSupervisor, next, pair} from '@lmco/core-runtime';
import {service} from '@lmco/smodule-navigation';
import {expect, it, vi} from 'vitest';
import {type LossesAnswer, makeConfirmLossesEffect} from './effects';
import {ADDRESS_LOSSES_MODAL} from './ids';
import './handlers';

const getLosses = vi.hoisted(() => vi.fn());
vi.mock('@lmco/smodule-current-order', async load => ({...(await load<object>()), getLosses}));

it('doesn’t ask about lost goods if the customer has left the screen since', async () => {
  const navigate = vi.spyOn(service, 'navigate').mockImplementation(() => {});
  const address = {city: 'Кленовск', street: 'улица Баумана', building: '36', lat: 56.5, lon: 44.9};
  const resultMsg = answerType<LossesAnswer>('answered');
  const map = defineModule({
    id: 'map',
    init: () => pair(undefined, makeConfirmLossesEffect({address, resultMsg})),
    update: () => next(undefined),
  });
  const openAndClose = async (isClosedEarly: boolean) => {
    const losses = Promise.resolve([{retailer: {id: 2}, offers: [{id: 7}]}]);
    getLosses.mockReturnValueOnce(losses);
    const [, {dispose}] = getSupervisor().spawn(map);
    if (isClosedEarly) dispose();
    await new Promise(resolve => setTimeout(resolve));
    dispose();
  };
  await openAndClose(true);
  expect(navigate).not.toHaveBeenCalled();
  await openAndClose(false);
  expect(navigate).toHaveBeenCalledWith(expect.objectContaining({name: ADDRESS_LOSSES_MODAL}));
});
