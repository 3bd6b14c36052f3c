type Aberto = Record<'folhaDaPeca' | 'folha' | 'gaveta' | 'apresentar' | 'foco', boolean>;

/** Back closes one thing at a time. The attach sheet, which lies over all of these, takes the key itself. */
export function oQueOVoltarFaz({ folhaDaPeca, folha, gaveta, apresentar, foco }: Aberto) {
  if (folhaDaPeca) return 'fecharFolhaDaPeca';
  if (folha) return 'fecharFolha';
  if (gaveta) return 'fecharGaveta';
  if (apresentar) return 'sairDeApresentar';
  return foco ? 'sairDoFoco' : 'sairDaPrancheta';
}
