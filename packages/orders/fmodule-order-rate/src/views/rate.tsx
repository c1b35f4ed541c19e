export {AnimatedStar, Rate} from '@lmco/dsgn-sstm/views';
