/** What became of a sign-in with Google that didn't fail. Null when Google left the proof of identity out. */
export type EntradaNoGoogle = { tipo: 'entrou'; idToken: string | null } | { tipo: 'cancelada' } | { tipo: 'emCurso' };
