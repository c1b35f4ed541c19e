import {answerType, defineModule, getSupervisor, next, pair} from '@lmco/core-runtime';
import {service, storeScreenName} from '@lmco/smodule-navigation';
import {expect, it, vi} from 'vitest';
import {type LossesAnswer, makeConfirmLossesEffect} from './effects';
import {ADDRESS_LOSSES_MODAL} from './ids';
import './handlers';

const getLosses = vi.hoisted(() => vi.fn());
vi.mock('@lmco/smodule-current-order', async load => ({...(await load<object>()), getLosses}));

const address = {city: 'Кленовск', street: 'улица Баумана', building: '36', lat: 56.5, lon: 44.9};
const resultMsg = answerType<LossesAnswer>('answered');
const wait = () => new Promise(resolve => setTimeout(resolve));

it('doesn’t ask about lost goods if the customer has left the screen since', async () => {
  const navigate = vi.spyOn(service, 'navigate').mockImplementation(() => {});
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
    await wait();
    dispose();
  };
  await openAndClose(true);
  expect(navigate).not.toHaveBeenCalled();
  await openAndClose(false);
  expect(navigate).toHaveBeenCalledWith(expect.objectContaining({name: ADDRESS_LOSSES_MODAL}));
});

it('cancels the move if the customer has closed the dialog that asked for it', async () => {
  const answers: unknown[] = [];
  const stadium = defineModule({
    id: 'stadium',
    init: () => pair(undefined, makeConfirmLossesEffect({address, dialog: storeScreenName, resultMsg})),
    update: ({data}: {readonly data: LossesAnswer}) => {
      answers.push(data);
      return next(undefined);
    },
  });
  getLosses.mockResolvedValue([]);
  for (const routes of [[], [{name: storeScreenName}]]) {
    vi.spyOn(service.ref, 'getRootState').mockReturnValue({routes} as never);
    getSupervisor().spawn(stadium);
    await wait();
  }
  expect(answers).toEqual(['cancelled', 'none']);
});
