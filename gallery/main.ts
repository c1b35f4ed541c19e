import {AppRegistry} from 'react-native';
import {App} from '.';

AppRegistry.registerComponent('gallery', () => App);
AppRegistry.runApplication('gallery', {rootTag: document.getElementById('root')});
