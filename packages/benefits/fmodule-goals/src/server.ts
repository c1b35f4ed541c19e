import * as z from '@lmco/core-schema';

const text = z.string();

const DueSchema = z.object({
  /** In UTC. */
  date: text,
  /** The remaining time as text. */
  formatted: text,
});

/** A segment of the progress bar, in percent: what is completed, and what orders in progress will add. */
const ProgressPartSchema = z.object({completed: z.number(), potential: z.optional(z.number())});
const ProgressSchema = z.object({description: text, parts: z.optional(z.validItems(ProgressPartSchema))});
export type GoalProgress = z.infer<typeof ProgressSchema>;

const RewardSchema = z.object({
  /** May contain `VEKTO_MARKER`. For a promo code, this is the code itself once it is issued. */
  value: text,
  params: z.object({
    /** "PROMO", "BONUS" or "CASHBACK". */
    type: text,
    promotionId: z.optional(text),
  }),
  url: text,
  backgroundColor: z.optional(text),
});
export type GoalReward = z.infer<typeof RewardSchema>;

const common = {
  id: text,
  /** "AVAILABLE", "SELECTED", "COMPLETED" or "FAILED". The server may add more values. */
  state: text,
};
const task = {...common, title: text, due: DueSchema, progress: ProgressSchema, reward: RewardSchema};

const GoalVariantSchema = z.object({
  ...task,
  logo: text,
  thumbnails: z.object({
    title: text,
    items: z.validItems(z.object({image: text, deeplink: z.optional(text)})),
  }),
});
export type GoalVariant = z.infer<typeof GoalVariantSchema>;

/** A goal with one or more variants, of which the customer selects one. */
export const PlainGoalSchema = z.object({
  ...common,
  kind: z.literal('PLAIN'),
  totalVariants: z.int(),
  notes: z.validItems(text),
  heroImage: text,
  variants: z.validItems(GoalVariantSchema),
});
/** `isUpdated` marks a goal that was selected in the app, until the server sends its new version. */
export type PlainGoal = z.infer<typeof PlainGoalSchema> & {readonly isUpdated?: boolean};

const CompositeGoalChildSchema = z.object({...task, kind: z.literal('COMPOSITE_CHILD'), step: z.int()});
export type CompositeGoalChild = z.infer<typeof CompositeGoalChildSchema>;

/** A goal with several steps, each with its own reward. */
export const CompositeGoalSchema = z.object({
  ...task,
  kind: z.literal('COMPOSITE_PARENT'),
  heroImage: text,
  notes: z.validItems(text),
  children: z.validItems(CompositeGoalChildSchema),
});
export type CompositeGoal = z.infer<typeof CompositeGoalSchema> & {readonly isUpdated?: boolean};

export type Goal = PlainGoal | CompositeGoal;

const GoalSchema = z.union([PlainGoalSchema, CompositeGoalSchema]);
export type GoalDTO = z.infer<typeof GoalSchema>;

/** A goal of a kind that this version of the app doesn't know. */
const NewerGoalSchema = z.object({kind: text.check(z.regex(/^(?!PLAIN$|COMPOSITE_PARENT$)/))});

export const GoalsResponseSchema = z.object({
  data: z.object({
    goals: z.mapped(z.validItems(z.union([GoalSchema, NewerGoalSchema])), records =>
      records.filter(
        (record): record is Goal => record.kind === 'PLAIN' || record.kind === 'COMPOSITE_PARENT',
      ),
    ),
    /** The rules of the whole promotion. */
    rulesUrl: z.optional(text),
  }),
});
export type GoalsResponse = z.infer<typeof GoalsResponseSchema>;
export const GoalsHttpSchema = {key: 'goals', shape: GoalsResponseSchema};

export const GoalHttpSchema = {key: 'goal', shape: z.object({data: GoalSchema})};
export type GoalResponse = z.infer<typeof GoalHttpSchema.shape>;
