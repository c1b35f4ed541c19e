import {activateNavigation} from './src/navigation';

activateNavigation();
