/** What customers are asked about at present; the app knows more moments at which it could ask. */
export const feedbackCampaigns = [
  {id: 'SHORT_HOME_RETAILER', question: 'Легко ли находить нужное на странице магазина?'},
  {id: 'RTE_LISTING_DROP', question: 'Удобно ли выбирать ресторан?'},
] as const;

interface CampaignAnswer {
  score: number;
  comment?: string | undefined;
}

/** What was answered, by the campaign. Guests answer too, so nobody's name stands there. */
export const createCampaignAnswers = () => {
  const given = new Map<string, CampaignAnswer[]>();
  return {
    add: (id: string, answer: CampaignAnswer) => void given.set(id, [...(given.get(id) ?? []), answer]),
  };
};
