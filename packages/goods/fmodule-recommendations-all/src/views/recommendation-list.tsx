import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import type {RecsAllFlags} from '../ids';
import {moduleDefinition} from '../module';
import {RecommendationListView, type RecommendationListViewProps} from './recommendation-list-view';

const ConnectedList = connect(moduleDefinition, RecommendationListView);

type Props = Omit<RecommendationListViewProps, 'state' | 'dispatch'> & {readonly flags: RecsAllFlags};

/** A list with its own module instance, which is disposed of on unmount. */
export const RecommendationList = (props: Props) => (
  <ConnectedList {...props} {...useDisposeOnUnmountHandler()} />
);
