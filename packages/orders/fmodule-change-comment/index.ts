export {openChangeComment} from './src/api';
export {CHANGE_COMMENT_SCREEN, INPUT_HEIGHT, MAX_LENGTH} from './src/ids';
export {ChangeCommentModule} from './src/module';
export {getErrorHumanMessage} from './src/server';
