import { beforeEach, test } from 'vitest';
import { CASOS, telefoneNovo } from './casos';

beforeEach(telefoneNovo);

for (const [nome, caso] of Object.entries(CASOS)) test(nome, caso);
