export type {Reception, Send} from './src/outbox';
export {Outbox} from './src/outbox';
export {postJson} from './src/post-json';
