import * as z from '@lmco/core-schema';
import {camelizeKeys, type Point} from '@lmco/core-utils';
import type {AdmDiv} from '@lmco/smodule-spb';

const text = z.optional(z.string());

const itemSchema = z.object({
  id: z.string(),
  type: z.string(),
  name: text,
  address_name: text,
  full_name: text,
  full_address_name: text,
  point: z.optional(z.object({lat: z.number(), lon: z.number()})),
  address: z.optional(
    z.object({
      components: z.optional(z.validItems(z.object({type: z.string(), street: text, number: text}))),
    }),
  ),
  adm_div: z.optional(z.validItems(z.object({type: z.string(), name: z.string()}))),
});

export const PlacesHttpSchema = {
  key: 'Places',
  shape: z.object({
    /** If nothing is found, the HTTP status is 200 too, but this code differs. */
    meta: z.object({code: z.number()}),
    result: z.optional(z.object({items: z.validItems(itemSchema)})),
  }),
};
export type PlacesHttpAnswer = z.infer<typeof PlacesHttpSchema.shape>;

export type AddressComponent = {
  readonly type: string;
  readonly street?: string;
  readonly number?: string;
};

export type PlacesItem = {
  readonly id: string;
  readonly type: string;
  readonly name?: string;
  readonly addressName?: string;
  readonly fullName?: string;
  readonly fullAddressName?: string;
  readonly point?: Point;
  readonly address?: {readonly components?: readonly AddressComponent[]};
  readonly admDiv?: readonly AdmDiv[];
};

export type PlacesAnswer = {
  readonly meta: {readonly code: number};
  readonly result?: {readonly items: readonly PlacesItem[]};
};

export const toPlacesAnswer = (answer: PlacesHttpAnswer): PlacesAnswer =>
  camelizeKeys(answer) as PlacesAnswer;
