import type {CompositeGoal, GoalVariant, PlainGoal} from './server';

// Goals for tests.

type SampleOptions = {readonly type?: string; readonly state?: string};

const makeTask = (id: string, {type = 'BONUS', state = 'AVAILABLE'}: SampleOptions) => ({
  id,
  state,
  title: id,
  due: {date: '2026-12-31T21:00:00Z', formatted: 'Ещё 7 дней'},
  progress: {description: '', parts: []},
  reward: {value: type === 'PROMO' ? 'Промо' : '300<olva_vekto>', params: {type}, url: ''},
});

export const makeVariant = (id: string, look: SampleOptions = {}): GoalVariant => ({
  ...makeTask(id, look),
  logo: '',
  thumbnails: {title: '', items: []},
});

export const makeGoal = (id: string, variants: GoalVariant[]): PlainGoal => ({
  id,
  kind: 'PLAIN',
  state: variants[0]?.state ?? 'AVAILABLE',
  totalVariants: variants.length,
  notes: [],
  heroImage: '',
  variants,
});

export const makeGoalWithSteps = (
  id: string,
  steps: readonly SampleOptions[],
  look: SampleOptions = {},
): CompositeGoal => ({
  ...makeTask(id, look),
  kind: 'COMPOSITE_PARENT',
  heroImage: '',
  notes: [],
  children: steps.map((step, index) => ({
    ...makeTask(`${id}-${index + 1}`, step),
    kind: 'COMPOSITE_CHILD',
    step: index + 1,
  })),
});
