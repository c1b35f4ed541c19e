import * as z from '@lmco/core-schema';

const text = z.string();

const DueSchema = z.object({
  /** In UTC. */
  date: text,
  /** What is left, in words. */
  formatted: text,
});

/** A segment of the bar, in percent: what is reached, and what orders under way will add. */
const ProgressPartSchema = z.object({completed: z.number(), potential: z.optional(z.number())});
const ProgressSchema = z.object({description: text, parts: z.optional(z.whatFits(ProgressPartSchema))});
export type GoalProgress = z.infer<typeof ProgressSchema>;

const RewardSchema = z.object({
  /** May hold the mark of the bonus programme. Of a promo code it is the code itself, once there is one. */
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
  /** "AVAILABLE", "SELECTED", "COMPLETED" or "FAILED"; the service may come to know more. */
  state: text,
};
const task = {...common, title: text, due: DueSchema, progress: ProgressSchema, reward: RewardSchema};

const GoalVariantSchema = z.object({
  ...task,
  logo: text,
  thumbnails: z.object({
    title: text,
    items: z.whatFits(z.object({image: text, deeplink: z.optional(text)})),
  }),
});
export type GoalVariant = z.infer<typeof GoalVariantSchema>;

/** Offers one or more variants, of which the customer takes one. */
export const PlainGoalSchema = z.object({
  ...common,
  kind: z.literal('PLAIN'),
  totalVariants: z.int(),
  notes: z.whatFits(text),
  heroImage: text,
  variants: z.whatFits(GoalVariantSchema),
});
/** `isUpdated` marks the one that was chosen here, before the service tells more of it. */
export type PlainGoal = z.infer<typeof PlainGoalSchema> & {readonly isUpdated?: boolean};

const CompositeGoalChildSchema = z.object({...task, kind: z.literal('COMPOSITE_CHILD'), step: z.int()});
export type CompositeGoalChild = z.infer<typeof CompositeGoalChildSchema>;

/** Goes by steps, each with a reward of its own. */
export const CompositeGoalSchema = z.object({
  ...task,
  kind: z.literal('COMPOSITE_PARENT'),
  heroImage: text,
  notes: z.whatFits(text),
  children: z.whatFits(CompositeGoalChildSchema),
});
export type CompositeGoal = z.infer<typeof CompositeGoalSchema> & {readonly isUpdated?: boolean};

export type Goal = PlainGoal | CompositeGoal;

const GoalSchema = z.union([PlainGoalSchema, CompositeGoalSchema]);
export type GoalDTO = z.infer<typeof GoalSchema>;

/** Of a kind that this version doesn't know yet. */
const NewerGoalSchema = z.object({kind: text.check(z.regex(/^(?!PLAIN$|COMPOSITE_PARENT$)/))});

export const GoalsResponseSchema = z.object({
  data: z.object({
    goals: z.mapped(z.whatFits(z.union([GoalSchema, NewerGoalSchema])), records =>
      records.filter(
        (record): record is Goal => record.kind === 'PLAIN' || record.kind === 'COMPOSITE_PARENT',
      ),
    ),
    /** Of the whole promotion. */
    rulesUrl: z.optional(text),
  }),
});
export type GoalsResponse = z.infer<typeof GoalsResponseSchema>;
export const GoalsHttpSchema = {key: 'goals', shape: GoalsResponseSchema};

export const GoalHttpSchema = {key: 'goal', shape: z.object({data: GoalSchema})};
export type GoalResponse = z.infer<typeof GoalHttpSchema.shape>;
