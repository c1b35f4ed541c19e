/*
 * Describes the answers for popular queries and completions as schemas, derives their types, and
 * builds the completions request. A `storeId` other than 0 is sent as `sid` alone; otherwise
 * `label`, `lat` and `lon` go out instead.
 */
import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';
import {ProductImageSchema} from '@lmco/smodule-products';
import type {SuggestionsFlags} from './state';

export const tenantId = 'lumeco';

export const SuggestionTypeDTO = {
  /** Goes on from what was typed. */
  COMPLETION_TYPE_TEXT: 'COMPLETION_TYPE_TEXT',
  /** Made up by the assistant. */
  COMPLETION_TYPE_GPT: 'COMPLETION_TYPE_GPT',
} as const;

/**
 * An `icon` of the wrong shape becomes `undefined` and the phrase stays. A missing `name` is not
 * forgiven in this way.
 */
const PopularPhraseSchema = z.object({
  name: z.string(),
  icon: z.catch(z.nullish(z.partial(ProductImageSchema)), undefined),
});
export type PopularPhrase = z.infer<typeof PopularPhraseSchema>;

/**
 * Either list may be null or missing. A `searchPhrases` that can't be read becomes `undefined`,
 * and `toPopularPhrases` then falls back to `searches`.
 */
export const PopularSuggestionsHttpSchema = {
  key: 'PopularSuggestions',
  shape: z.object({
    suggestion: z.object({
      searches: z.nullish(z.catch(z.whatFits(z.string()), [])),
      searchPhrases: z.catch(z.nullish(z.whatFits(PopularPhraseSchema)), undefined),
    }),
  }),
};
export type PopularAnswer = z.infer<typeof PopularSuggestionsHttpSchema.shape>;

const CompletionSchema = z.object({completion: z.array(z.object({text: z.string()}))});

/**
 * `type` and key belong together: typed completions are under `text`, generated ones under `gpt`.
 */
const SuggestionSchema = z.union([
  z.object({type: z.literal(SuggestionTypeDTO.COMPLETION_TYPE_TEXT), text: CompletionSchema}),
  z.object({type: z.literal(SuggestionTypeDTO.COMPLETION_TYPE_GPT), gpt: CompletionSchema}),
]);
export type SuggestionDTO = z.infer<typeof SuggestionSchema>;

export const RealtimeSuggestionsHttpSchema = {
  key: 'RealtimeSuggestions',
  shape: z.object({suggests: z.whatFits(SuggestionSchema)}),
};
export type RealtimeAnswer = z.infer<typeof RealtimeSuggestionsHttpSchema.shape>;

/** Completions for one store, or for all shops of a kind around a place. */
export const realtimeSuggestions = (q: string, {storeId, label, lat, lon}: SuggestionsFlags) =>
  withQuery(endpoint`suggestions`, {q, tenantId, ...(storeId ? {sid: storeId} : {label, lat, lon})});

/**
 * Checking `type` is enough to know which key exists, so after a `false` the caller may read
 * `gpt`.
 */
export const isTextSuggestion = (
  suggestion: SuggestionDTO,
): suggestion is Extract<SuggestionDTO, {readonly text: unknown}> =>
  suggestion.type === SuggestionTypeDTO.COMPLETION_TYPE_TEXT;
