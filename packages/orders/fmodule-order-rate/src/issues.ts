import type {ChosenIssue} from './combined/state';
import type {RateKind, ReviewIssue} from './server';

const GOOD_SCORE = 4;

/** Groups the scores that share their issues: 1 to 3, then 4, then 5. */
const getScoreGroup = (rate: number): number => Math.sign(rate - GOOD_SCORE);

/** Returns the issues of a part that match the score, in the order of the server. */
export const getIssuesFor = (
  issues: readonly ReviewIssue[],
  kind: RateKind,
  score: number | null,
): readonly ReviewIssue[] =>
  score
    ? issues.filter(issue => issue.kind === kind && getScoreGroup(issue.maxRate) === getScoreGroup(score))
    : [];

/** Selects or deselects an issue for a score. */
export const toggleIssue = (
  chosen: readonly ChosenIssue[],
  {id, rate}: ChosenIssue,
): readonly ChosenIssue[] => {
  const others = chosen.filter(issue => issue.id !== id || issue.rate !== rate);
  return others.length < chosen.length ? others : [...others, {id, rate}];
};
