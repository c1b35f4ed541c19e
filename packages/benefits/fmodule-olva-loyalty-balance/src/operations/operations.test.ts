import {makeTestEnv, runMessagesWith} from '@lmco/core-runtime/testing';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {moduleDefinition, msgs} from './module';

const walk = runMessagesWith(moduleDefinition.update, makeTestEnv());

it('loads the operations when the customer retries after a failure', () => {
  const failed = walk({}, msgs.operationsLoaded(makeErrorAnswer(0))).state;
  expect(failed.answer?.ok).toBe(false);
  const retried = walk(failed, msgs.tapRetry());
  expect(retried.state.answer).toBeUndefined();
  expect(retried.effects).toContain('/operations');
  const loaded = walk(retried.state, msgs.operationsLoaded(makeAnswer({operations: []}))).state;
  expect(loaded.answer).toEqual({ok: true, success: {operations: []}});
});
