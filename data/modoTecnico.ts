export const PERFIS_TECNICOS: readonly string[] = ['treinador_gr', 'profissional_saude', 'fisio'];

/** Whether somebody reads posture observations in the technical wording: a technical profile, once verified. */
export const modoTecnico = (perfil: string | null | undefined, verificado: unknown): boolean =>
  verificado === true && PERFIS_TECNICOS.includes(perfil ?? '');
