export {B2bProfileScreen} from './src/views/late-profile-screen';
