import * as z from '@lmco/core-schema';

const FLAG_NAME = 'is_codepush_enabled';

const Flag = z.object({params: z.object({feature_state: z.string()})});
const Answer = z.object({
  data: z.object({groups: z.record(z.string(), z.object({[FLAG_NAME]: z.optional(Flag)}))}),
});
export type CodePushFlag = z.infer<typeof Answer>;

export const CodePushFlagHttpSchema = {key: 'CodePushFlag', shape: Answer};

export const isEnabled = ({data}: CodePushFlag): boolean =>
  Object.values(data.groups).some(group => group[FLAG_NAME]?.params.feature_state === '1');
