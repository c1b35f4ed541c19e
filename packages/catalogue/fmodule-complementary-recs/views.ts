export {ComplementaryRecs} from './src/views/complementary-recs';
