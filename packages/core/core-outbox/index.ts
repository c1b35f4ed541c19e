export type {DeliveryResult, Send} from './src/outbox';
export {Outbox} from './src/outbox';
export {postJson} from './src/post-json';
