import {delay} from '@lmco/core-utils';
import {expect, it, vi} from 'vitest';

const made = vi.hoisted(() => vi.fn());
vi.mock('../service/world/customers', async original => {
  made();
  await delay(100);
  return original();
});

it('makes a mock once, however many import it while that takes its time', async () => {
  await Promise.all([import('../service/world/debts'), import('../service/world/payments')]);
  expect(made).toHaveBeenCalledOnce();
});
