import type {Env} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {formSchemaIndividual, formSchemaOrganization} from './form';
import type {Flags} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {init, onDispose, update} from './update';

const ORGANIZATION = '0012345673';
const ENTREPRENEUR = '001234567887';

type Field = {readonly value: string; readonly isDirty?: boolean};

const open = (inn: string, fields: Record<string, Field>) => {
  const env = {
    id: 'create',
    flags: {companyId: 501, inn},
    state: {get: (id: string) => (id === 'form' ? {data: {fields}} : undefined)},
  } as unknown as Env<Flags>;
  let [state] = init(env);
  const send = (message: Msg): string => {
    const [after, effects] = update(message, state, env);
    state = after;
    // The request body is JSON inside this JSON, so its quotes are escaped.
    return JSON.stringify(effects).replaceAll('\\"', '"');
  };
  send(msgs.formSpawned({ok: true, instanceId: 'form'} as never));
  return {send, leave: () => JSON.stringify(onDispose(state, env)), get: () => state};
};

it.each([
  ['00120100', false],
  ['001201001', true],
  ['7710AB001', true],
  ['0012010011', false],
])('accepts only nine characters as a KPP: %s', (code, isRight) => {
  const {error} = z.safeParse(formSchemaOrganization.shape.buyerKpp, code);
  expect(error?.issues[0]?.message).toBe(isRight ? undefined : 'Некорректный КПП');
});

it('rejects a name that consists of spaces', () => {
  expect(z.safeParse(formSchemaIndividual, {buyerName: ' ', buyerAddress: 'Казань'}).success).toBe(false);
});

it('fills only untouched fields when the data of the tax office arrives late', () => {
  const page = open(ORGANIZATION, {
    buyerName: {value: 'Склад', isDirty: true},
    buyerAddress: {value: '', isDirty: true},
    buyerKpp: {value: ''},
  });
  const known = {legalEntity: {name: 'Горизонт', address: 'Казань', kpp: '001201001'}};
  const filled = page.send(msgs.companyDataLoaded(makeAnswer(known)));
  expect(filled).toContain('"fields":{"buyerKpp":"001201001"}');
});

const PERSON = {buyerName: {value: ' ИП Галеев '}, buyerAddress: {value: 'Казань'}};
const submit = (page: ReturnType<typeof open>) =>
  page.send(msgs.formValidated({ok: true, success: {}} as never));

it('sends no fields of organisations for a sole proprietor', () => {
  const sent = submit(open(ENTREPRENEUR, PERSON));
  const expected = {company_id: 501, inn: ENTREPRENEUR, name: 'ИП Галеев', address: 'Казань'};
  expect(sent).toContain(`{"company_document":${JSON.stringify(expected)}}`);
});

it('doesn’t create requisites twice after a lost response, and keeps what was typed after a refusal', () => {
  const sent = {companyId: 501, inn: ENTREPRENEUR, name: 'ИП Галеев', address: 'Казань'};
  const made = {...sent, id: 7, existingEdm: false, paymentTool: {id: 907}};
  const page = open(ENTREPRENEUR, PERSON);
  submit(page);
  expect(page.send(msgs.documentCreated(makeErrorAnswer(0, undefined, {sent})))).toContain(
    'b2b/companies/501/documents',
  );
  const found = page.send(
    msgs.knownDocumentsLoaded(makeAnswer({hasEdm: false, companyDocuments: [made]}, {sent})),
  );
  expect(found).toMatch(/addNewRequisites.*"id":7/);
  // After a success, the next form starts empty.
  expect(page.leave()).not.toContain('keepTypedRequisites');

  const other = open(ENTREPRENEUR, PERSON);
  submit(other);
  expect(other.send(msgs.documentCreated(makeErrorAnswer(422, {}, {sent})))).toContain('Попробуйте ещё раз');
  expect(other.get().type).toBe('READY');
  // The customer has left the company on another device. Another module shows a message about that.
  submit(other);
  expect(other.send(msgs.documentCreated(makeErrorAnswer(404, {}, {sent})))).toBe('[]');
  expect(other.leave()).toMatch(/keepTypedRequisites.*ИП Галеев/);
});
