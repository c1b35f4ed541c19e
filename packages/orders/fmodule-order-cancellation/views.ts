export {CommentScreen, OrderCancellationCommentScreen} from './src/views/comment-screen';
export {ReasonsList} from './src/views/reasons-list';
export {ReasonsListSkeleton} from './src/views/reasons-list-skeleton';
export {CancellationReasonsScreen, OrderCancellationReasonsScreenConnected} from './src/views/reasons-screen';
