export {ChangeCommentModal} from './src/views/change-comment-modal';
