import {GoalHead} from './goal-head';
import type {VariantProps} from './variant-parts';
import {findVariant, selectNotes, VariantActions, VariantChoice} from './variant-parts';

/** The earlier design of a goal with one variant or several to choose from. */
export const SingleGoalVariantComponent = (props: VariantProps) => {
  const {goal} = props;
  const variant = findVariant(props);
  return (
    <>
      {goal.variants.length > 1 ? (
        <VariantChoice {...props} />
      ) : (
        <GoalHead goal={variant} notes={selectNotes(goal, variant)} />
      )}
      <VariantActions {...props} />
    </>
  );
};
