import {delay} from '@lmco/core-utils';
import {expect, it, vi} from 'vitest';

const made = vi.hoisted(() => vi.fn());
vi.mock('../service/world/customers', async original => {
  made();
  await delay(100);
  return original();
});

it('creates a mock once, even if several modules import it while it is being created', async () => {
  await Promise.all([import('../service/world/debts'), import('../service/world/payments')]);
  expect(made).toHaveBeenCalledOnce();
});
