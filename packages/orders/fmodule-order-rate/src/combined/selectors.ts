import {getIssuesFor} from '../issues';
import type {ReviewIssue} from '../server';
import type {CombinedState, Content, Rate, RateKey, RateScreenState} from './state';

export const RATE_KEYS: readonly RateKey[] = ['assembly', 'shipping'];

/** A pickup order has no delivery to rate. */
export const getRateKeys = ({reviewable}: Pick<Content, 'reviewable'>): readonly RateKey[] =>
  reviewable.isPickup ? ['assembly'] : RATE_KEYS;

const BEST_SCORE = 5;

/** Returns the issues to choose from. A customer who gives the best score isn't asked what was wrong. */
const getOfferedIssues = (content: Content, key: RateKey): readonly ReviewIssue[] => {
  const {score} = content[key];
  return score === BEST_SCORE ? [] : getIssuesFor(content.reviewable.issues, key, score);
};

/** Returns the chosen issues that still match the score. */
export const getChosenIds = (content: Content, key: RateKey): readonly number[] => {
  const chosen = new Set(content[key].issues.map(({id}) => id));
  return getOfferedIssues(content, key).flatMap(({id}) => (chosen.has(id) ? id : []));
};

/** Selects or deselects an issue, no matter for which score it was chosen. */
export const toggleShownIssue = (content: Content, key: RateKey, id: number): Partial<Rate> => {
  const {issues, score} = content[key];
  const others = issues.filter(issue => issue.id !== id);
  return {issues: getChosenIds(content, key).includes(id) ? others : [...others, {id, rate: score ?? 0}]};
};

export const getShownIssues = (content: Content) => ({
  issues: getRateKeys(content).flatMap(key => getOfferedIssues(content, key)),
  selectedIds: getRateKeys(content).flatMap(key => getChosenIds(content, key)),
});

/** Whether everything that was rated has the best score. */
export const hasOnlyBestScores = (content: Content): boolean => {
  const scores = getRateKeys(content).flatMap(key => content[key].score ?? []);
  return scores.length > 0 && scores.every(score => score === BEST_SCORE);
};

export const isRated = ({score}: Rate): boolean => score !== null;

/** Returns the state of the screen, or `null` while it isn't open. */
export const selectCombinedRateState = ({
  rateScreen,
}: CombinedState): {readonly screen: RateScreenState | null} => ({
  screen: rateScreen,
});
