import * as z from '@lmco/core-schema';

export const CustomerSegmentationSchema = z.object({data: z.object({segments: z.validItems(z.string())})});
export type CustomerSegmentation = z.infer<typeof CustomerSegmentationSchema>;
