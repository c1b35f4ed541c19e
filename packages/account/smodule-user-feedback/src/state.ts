import type {CampaignId} from './campaigns';
import type {RunningCampaign} from './server';

export type State = {
  /** `undefined` until the campaigns have loaded. */
  readonly campaigns?: readonly RunningCampaign[] | undefined;
  /** Campaigns that were shown on this device. `undefined` until they have loaded from storage. */
  readonly shownCampaigns?: readonly string[] | undefined;
  /** The last campaign that was started. */
  readonly started?: CampaignId | undefined;
  /** The campaign in the open bottom sheet. */
  readonly shown?: RunningCampaign | undefined;
  readonly score: number;
  readonly comment: string;
  readonly isSending?: boolean;
};

/** Returns the started campaign, if it is running and the customer hasn't been asked yet. */
export const findDueCampaign = ({campaigns, shownCampaigns, started}: State): RunningCampaign | undefined =>
  shownCampaigns && started && !shownCampaigns.includes(started)
    ? campaigns?.find(({id}) => id === started)
    : undefined;

export const hasUnsentComment = ({shown, comment, isSending}: State): boolean =>
  shown !== undefined && !isSending && comment.trim() !== '';
