/** The active surveys. The app supports more than these. */
export const feedbackCampaigns = [
  {id: 'SHORT_HOME_RETAILER', question: 'Легко ли находить нужное на странице магазина?'},
  {id: 'RTE_LISTING_DROP', question: 'Удобно ли выбирать ресторан?'},
] as const;

interface CampaignAnswer {
  score: number;
  comment?: string | undefined;
}

/** Responses to the surveys, by survey. They are anonymous, because guests respond too. */
export const createCampaignAnswers = () => {
  const given = new Map<string, CampaignAnswer[]>();
  return {
    add: (id: string, answer: CampaignAnswer) => void given.set(id, [...(given.get(id) ?? []), answer]),
  };
};
