// The order matters: `page` corrects the URL before other code reads it, and `begin` starts the app before
// its views load.
import './src/app/page';
import './src/app/late-features';
import './src/app/begin';
import './src/app/first-pages';
import './src/app/other-tabs';
import {AppRegistry} from 'react-native';
import {App} from './src/app/app';

AppRegistry.registerComponent('main', () => App);
AppRegistry.runApplication('main', {rootTag: document.getElementById('root')});
