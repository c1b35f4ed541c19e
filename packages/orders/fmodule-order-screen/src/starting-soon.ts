import type {AnswerType, Effects} from '@lmco/core-runtime';
import {parseJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect} from '@lmco/core-storage';
import {SLOT_STARTING_SOON_SHIPMENTS} from './ids';

export const SLOT_STARTING_SOON_SHIPMENTS_LIMIT = 10;

const StoredSchema = z.catch(z.array(z.string()), []);

export const makeReadStartingSoonEffect = (resultMsgType: AnswerType<StoredText>): Effects =>
  makeGetItemEffect({key: SLOT_STARTING_SOON_SHIPMENTS, resultMsgType});

export const readStartingSoon = (text: string | null | undefined): readonly string[] => {
  const stored = parseJSON(text ?? '[]');
  return stored.ok ? z.parse(StoredSchema, stored.success).slice(-SLOT_STARTING_SOON_SHIPMENTS_LIMIT) : [];
};
