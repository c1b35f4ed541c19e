import type {AnswerType, Effects} from '@lmco/core-runtime';
import {parseJSON, stringifyJSON} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {StoredText} from '@lmco/core-storage';
import {makeGetItemEffect, makeSetItemEffect} from '@lmco/core-storage';
import {SLOT_STARTING_SOON_SHIPMENTS} from './ids';

export const SLOT_STARTING_SOON_SHIPMENTS_LIMIT = 10;

const StoredSchema = z.catch(z.array(z.string()), []);

export const makeReadStartingSoonEffect = (resultMsgType: AnswerType<StoredText>): Effects =>
  makeGetItemEffect({key: SLOT_STARTING_SOON_SHIPMENTS, resultMsgType});

export const readStartingSoon = (text: string | null | undefined): readonly string[] => {
  try {
    return z.parse(StoredSchema, text ? parseJSON(text) : []);
  } catch {
    return [];
  }
};

export const addStartingSoon = (known: readonly string[], shipmentNumber: string): readonly string[] =>
  known.includes(shipmentNumber)
    ? known
    : [...known, shipmentNumber].slice(-SLOT_STARTING_SOON_SHIPMENTS_LIMIT);

export const makeSaveStartingSoonEffect = (shipments: readonly string[]): Effects =>
  makeSetItemEffect({key: SLOT_STARTING_SOON_SHIPMENTS, item: stringifyJSON(shipments)});
