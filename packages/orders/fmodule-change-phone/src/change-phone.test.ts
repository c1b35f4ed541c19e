import type {AnswerType, Effects} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {ChangePhoneParams} from './ids';
import {ChangePhoneNumberModule} from './module';

/** Replies to requests with the prepared responses, and records all effects. */
class TestModule extends ChangePhoneNumberModule {
  declare answers: unknown[];
  declare sent: string[];

  override processFx(effects: readonly Effects[]): void {
    this.sent = [...(this.sent ?? []), JSON.stringify(effects)];
  }

  override async execFx<Data>(effects: Effects): Promise<Data> {
    this.processFx([effects]);
    return undefined as Data;
  }

  override async execCb<Data>(_: AnswerType<Data>, effects: Effects): Promise<Data> {
    this.processFx([effects]);
    return this.answers.shift() as Data;
  }
}

const begin = (params: Partial<ChangePhoneParams> = {}) =>
  new TestModule({shipmentNumber: 'C1-101', phone: '+7 916 123-45-67', ...params});

it('explains what is wrong with a number, and doesn’t send it', async () => {
  const module = begin();
  for (const [digits, text] of [
    ['', 'Кажется, вы не ввели номер телефона'],
    ['916123', 'Кажется, номер телефона введён неверно'],
  ] as const) {
    module.changePhone(digits);
    await module.save();
    expect(module.state.get().error).toBe(text);
  }
  expect(module.sent.join()).not.toContain('C1-101');
  module.changePhone('9161234567');
  expect(module.state.get().error).toBeUndefined();
});

it('keeps a refused number, saves a valid one once, and passes it to the invoker', async () => {
  const module = begin({invoker: {moduleId: 'order', resultMsg: 'phoneChanged' as AnswerType<string>}});
  module.changePhone('9260000022');
  module.answers = [
    makeErrorAnswer(422, {errorMessages: [{humanMessage: 'Заказ уже привезли'}]}),
    makeAnswer(undefined),
  ];
  await module.save();
  expect(module.state.get()).toEqual({phone: '79260000022', isSaving: false});
  expect(module.sent.join()).toContain('Заказ уже привезли');
  expect(module.sent.join()).not.toContain('phoneChanged');

  module.sent = [];
  await Promise.all([module.saveAndClose(), module.saveAndClose()]);
  const done = module.sent.join();
  expect(done.match(/"PATCH"/g)).toHaveLength(1);
  expect(done).toMatch(
    /"phoneChanged","data":"\+79260000022".*Вы поменяли телефон.*Phone Number Changed.*back/,
  );
});

it('saves the original number again if it is unknown which one the order has', async () => {
  const module = begin();
  module.changePhone('9260000022');
  module.answers = [makeErrorAnswer(0), makeAnswer(undefined)];
  await module.save();
  module.changePhone('9161234567');
  await module.save();
  expect(module.sent.join().match(/"PATCH"/g)).toHaveLength(2);
});

it('closes at once if the number is the same in another format', async () => {
  const module = begin({phone: '89161234567', isAvailable: false});
  expect(module.sent.join()).toContain('"availableChangingPhone":false');
  module.sent = [];
  module.changePhone('9161234567');
  expect(module.hasChangesToSave()).toBe(false);
  await module.saveAndClose();
  expect(module.sent.join()).toMatch(/back/);
  expect(module.sent.join()).not.toContain('916');
});
