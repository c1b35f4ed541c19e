export {ChangeQuestion} from './src/views/change-question';
