import * as z from '@lmco/core-schema';
import {endpoint} from '@lmco/smodule-http';

const ReasonSchema = z.object({id: z.union([z.string(), z.number()]), description: z.string()});
export type CancellationReason = z.infer<typeof ReasonSchema>;

export const CancellationReasonsHttpSchema = {
  key: 'OrderCancellationReasons',
  shape: z.object({cancellationReasons: z.validItems(ReasonSchema)}),
};
export type CancellationReasonsAnswer = z.infer<typeof CancellationReasonsHttpSchema.shape>;

export const reasonsPath = (shipmentNumber: string) =>
  endpoint`shipments/${{shipmentNumber}}/cancellation_reasons`;
export const cancelPath = (shipmentNumber: string) => endpoint`shipments/${{shipmentNumber}}/cancel`;
