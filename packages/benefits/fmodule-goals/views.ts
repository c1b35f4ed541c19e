export {GoalsBannersCarousel} from './src/views/late-carousel';
export {Markdown} from './src/views/markdown';
export {Progress} from './src/views/progress';
export {Reward} from './src/views/reward';
