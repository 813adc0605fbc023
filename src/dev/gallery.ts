export { Chrome } from './Chrome';
export { Components } from './Components';
export { Foundations } from './Foundations';
export { Inputs } from './Inputs';
export { Lists } from './Lists';
export { Overlays } from './Overlays';
export { Pushed } from './Pushed';
export { Selection } from './Selection';
