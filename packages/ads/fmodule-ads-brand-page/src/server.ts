import * as z from '@lmco/core-schema';

const StatisticsDataSchema = z.object({description: z.string(), value: z.string()});

const StatisticsSchema = z.object({
  discountSum: z.optional(StatisticsDataSchema),
  popularRetailer: z.optional(StatisticsDataSchema),
  popularSku: z.optional(StatisticsDataSchema),
  quantitySum: z.optional(StatisticsDataSchema),
});

const StyleDataSchema = z.object({startColor: z.string(), endColor: z.string(), logoUrl: z.string()});

const TaskDataSchema = z.object({
  name: z.string(),
  description: z.string(),
  completed: z.boolean(),
  currentScore: z.number(),
  targetScore: z.number(),
  startDateAt: z.string(),
  endDateAt: z.string(),
  promocode: z.string(),
});

const BrandPageDataSchema = z.object({
  id: z.string(),
  title: z.string(),
  subtitle: z.string(),
  tasks: z.validItems(TaskDataSchema),
  style: StyleDataSchema,
  statistics: StatisticsSchema,
  agreementUrl: z.string(),
});

export const BrandPageResponseSchema = {key: 'AdsBrandPage', shape: z.object({data: BrandPageDataSchema})};

export type BrandPageAnswer = z.infer<typeof BrandPageResponseSchema.shape>;
export type BrandPageData = BrandPageAnswer['data'];
export type StatisticsData = z.infer<typeof StatisticsDataSchema>;
export type Statistics = z.infer<typeof StatisticsSchema>;
export type TaskData = z.infer<typeof TaskDataSchema>;
