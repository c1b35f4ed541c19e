import type {IconName} from '@lmco/dsgn-sstm';
import {IconNames} from '@lmco/dsgn-sstm';
import type {PointFields} from '@lmco/smodule-daas-select-address';
import {t as tStep} from './texts';
import {formValidators, getValidationError} from './validators';

export const STEPS = ['from', 'to', 'when', 'payment'] as const;
export type Step = (typeof STEPS)[number];

export type StepSection = {
  readonly progress: 'active' | 'inactive' | 'complete';
  readonly icon: IconName;
  readonly title: string;
  readonly titleFull?: string;
  /** Whether the customer can open this step. */
  readonly isMoveEnabled: boolean;
};
export type Sections = Readonly<Record<Step, StepSection>>;

const stepLabels: Readonly<Record<Step, Pick<StepSection, 'icon' | 'title' | 'titleFull'>>> = {
  from: {icon: IconNames.deliveryParcel24, title: tStep('steps.from')},
  to: {icon: IconNames.deliveryPin24, title: tStep('steps.to')},
  when: {icon: IconNames.lineTime24, title: tStep('steps.when'), titleFull: tStep('whenFull')},
  payment: {
    icon: IconNames.paymentWallet24,
    title: tStep('steps.payment'),
    titleFull: tStep('paymentFull'),
  },
};

/** Returns the state of all steps. A step can be opened if all steps before it are complete. */
export const getSections = (active: Step, isDone: Readonly<Record<Step, boolean>>): Sections => {
  let isReachable = true;
  const entries = STEPS.map(step => {
    const isActive = step === active;
    const isMoveEnabled = isReachable && !isActive;
    const progress = isActive ? 'active' : isReachable && isDone[step] ? 'complete' : 'inactive';
    isReachable &&= isDone[step];
    return [step, {...stepLabels[step], progress, isMoveEnabled}] as const;
  });
  return Object.fromEntries(entries) as Sections;
};

export type FieldErrors = Partial<Record<keyof PointFields, string>>;

const rules = {
  phone: formValidators.phone,
  floor: formValidators.optionalNumber,
  entrance: formValidators.optionalNumber,
} as const;

export const getFieldErrors = (fields: PointFields): FieldErrors =>
  Object.fromEntries(
    Object.entries(rules).flatMap(([field, rule]) => {
      const error = getValidationError(rule, fields[field as keyof typeof rules]);
      return error === undefined ? [] : [[field, error]];
    }),
  );
