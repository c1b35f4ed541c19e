export {BusinessLunchEntrypoint} from './src/entry/views/late-entrypoint';
