import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

export const surveyPaths = {
  list: () => endpoint`surveys`,
  complete: (id: number) => endpoint`surveys/${{id}}/complete`,
};

const Answer = z.object({
  uuid: z.string(),
  /** "INPUT" if the customer types the answer. With all other kinds, they choose it. */
  kind: z.string(),
  value: z.nullish(z.string()),
  /** "DATE" or "TEXT". All other types accept only digits. */
  inputType: z.nullish(z.string()),
  placeholder: z.nullish(z.string()),
});
export type Answer = z.infer<typeof Answer>;

const Question = z.object({
  uuid: z.string(),
  title: z.string(),
  description: z.nullish(z.string()),
  isRequired: z.optional(z.boolean()),
  answers: z.array(Answer),
});
export type Question = z.infer<typeof Question>;

const Survey = z.object({
  uuid: z.string(),
  id: z.number(),
  title: z.string(),
  description: z.nullish(z.string()),
  /** The screen on which the survey appears. Without one, it is only opened by a link. */
  place: z.nullish(z.string()),
  questions: z.array(Question),
  /** Text at the end of the survey. */
  thanks: z.nullish(z.string()),
});
export type Survey = z.infer<typeof Survey>;

export const SurveysHttpSchema = {
  key: 'Surveys',
  shape: z.object({surveys: z.validItems(Survey)}),
};
export type SurveysAnswer = z.infer<typeof SurveysHttpSchema.shape>;
