/** The least that a page of the toolkit costs, for `bench_first_screen.ts`. */
import { createRoot } from 'react-dom/client';
import { Text } from 'react-native';

const root = document.getElementById('root');
if (root) createRoot(root).render(<Text>One text</Text>);
