import * as z from '@lmco/core-schema';
import type {PathEntry} from '@lmco/smodule-http';
import {endpoint} from '@lmco/smodule-http';

export const EQuestionsType = {
  PHONE: 'PHONE',
  EMAIL: 'EMAIL',
  FIRSTNAME: 'FIRSTNAME',
  LASTNAME: 'LASTNAME',
  DATE: 'DATE',
  INPUT: 'INPUT',
  TEXTAREA: 'TEXTAREA',
  SELECT: 'SELECT',
  MULTISELECT: 'MULTISELECT',
} as const;

const text = z.string();
const PictureSchema = z.object({fullUrl: text});

const QuestionSchema = z.object({
  id: text,
  title: text,
  type: z.enum(EQuestionsType),
  required: z.boolean(),
  /** The options of a question with a choice. */
  availableAnswers: z.validItems(z.object({id: text, value: text})),
});

export const AdsLeadFormDataSchema = z.object({
  id: text,
  title: text,
  subtitle: text,
  logo: PictureSchema,
  image: PictureSchema,
  // Not `validItems`: a form without one of its questions couldn't be answered.
  sections: z.array(z.object({id: text, title: text, questions: z.array(QuestionSchema)})),
  personalDataConsent: z.object({
    consentTitle: text,
    consentUrl: text,
    requestAdvertisingNewsletter: z.boolean(),
  }),
  privacyPolicy: z.object({policyTitle: text, policyUrl: text}),
  finalScreenInfo: z.object({title: text, subtitle: text, buttonText: text, buttonUrl: text}),
});

export const AdsLeadFormResponseSchema = {key: 'AdsLeadForm', shape: z.object({data: AdsLeadFormDataSchema})};

export type LeadFormAnswer = z.infer<typeof AdsLeadFormResponseSchema.shape>;
export type LeadForm = LeadFormAnswer['data'];
export type Section = LeadForm['sections'][number];
export type Question = Section['questions'][number];

export const pollPath = (pollUuid: string): PathEntry => endpoint`ads/lead_polls/${{pollUuid}}`;
