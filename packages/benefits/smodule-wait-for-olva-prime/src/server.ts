import type {AnswerType, Effects} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import type {HttpAnswer} from '@lmco/smodule-http';
import {Paths, publicHttpApi} from '@lmco/smodule-http';

/** What the payment page has added to the address by which it leads back. */
export type AttachQuery = Readonly<Record<string, string>>;
export const AttachQuerySchema = z.record(z.string(), z.string());

const AppliedAttachHttpSchema = {
  key: 'PrimeAppliedAttach',
  shape: z.object({isPrimeApplied: z.boolean()}),
};
export type AppliedAttach = z.infer<typeof AppliedAttachHttpSchema.shape>;

type AttachRequest = {
  readonly query: AttachQuery;
  readonly invoker: {readonly moduleId: string; readonly resultMsg: AnswerType<HttpAnswer<AppliedAttach>>};
};

/** Asking twice does no harm: the service knows the payment. */
export const makeAttachPrimeEffect = ({query, invoker}: AttachRequest): Effects =>
  publicHttpApi.post({
    path: Paths.OlvaPrimeService.PrimeAppliedAttach(),
    body: JSON.stringify(query),
    schema: AppliedAttachHttpSchema,
    requestId: invoker.moduleId,
    replaces: true,
    invoker,
  });
