import type {CampaignId} from './campaigns';
import type {RunningCampaign} from './server';

export type State = {
  /** Nothing until the service has told. */
  readonly campaigns?: readonly RunningCampaign[] | undefined;
  /** About what this phone has asked already; nothing until it has told. */
  readonly asked?: readonly string[] | undefined;
  /** Of several the last one counts. */
  readonly started?: CampaignId | undefined;
  /** What the sheet asks. */
  readonly shown?: RunningCampaign | undefined;
  readonly score: number;
  readonly comment: string;
  /** The answer is on its way. */
  readonly isSending?: boolean;
};

/** The one that was started, if it runs and the customer wasn't asked yet. */
export const findDue = ({campaigns, asked, started}: State): RunningCampaign | undefined =>
  asked && started && !asked.includes(started) ? campaigns?.find(({id}) => id === started) : undefined;

export const hasUnsentComment = ({shown, comment, isSending}: State): boolean =>
  shown !== undefined && !isSending && comment.trim() !== '';
