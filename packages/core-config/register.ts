import './src/env';
